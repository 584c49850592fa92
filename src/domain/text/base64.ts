// Every script engine that the app runs on has these two; only browsers' types name them.
declare function btoa(bytes: string): string;
declare function atob(text: string): string;

export const toBase64 = (bytes: Uint8Array) => btoa(String.fromCharCode(...bytes));
export const fromBase64 = (text: string) => Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
