/**
 * Pictures that have to outlive the app's process, each under a name of its own. `keptPictures` of this folder. The address
 * of a fresh photo is good only while the app runs, or until the system tidies up.
 */
export interface KeptPictures {
  keep(name: string, uri: string): Promise<void>;
  /** Its address in this run of the app, or null when there is none of that name. */
  find(name: string): Promise<string | null>;
  remove(name: string): Promise<void>;
}
