// What the phones' engine has beyond the language and React Native's own declarations.
declare function atob(encoded: string): string;
