// What the phones' JavaScript engine has beyond React Native's own declarations.
declare function atob(encoded: string): string;
