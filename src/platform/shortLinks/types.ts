/** The short-link service. `shortLinks` of this folder. */
export interface ShortLinks {
  /** A short address that leads to the link. */
  create(link: string): Promise<string>;
  /** The link that a short address leads to; any other address comes back as it is. */
  resolve(address: string): Promise<string>;
}
