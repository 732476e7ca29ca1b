/** Short texts in the device's protected key storage. `secrets` of this folder. Names: letters, digits, ".", "-", "_". */
export interface SecretStorage {
  read(name: string): Promise<string | null>;
  write(name: string, text: string): Promise<void>;
  remove(name: string): Promise<void>;
}
