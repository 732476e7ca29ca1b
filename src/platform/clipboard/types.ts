/** The clipboard. `clipboard` of this folder. */
export interface Clipboard {
  write(text: string): Promise<void>;
  read(): Promise<string>;
}
