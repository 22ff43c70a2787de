namespace Sevens;
