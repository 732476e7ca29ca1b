const DANGEROUS = /^(?:javascript|data|file|content|blob|vbscript|filesystem|view-source):/i;

/**
 * Addresses that would run a text as a program or read files of the device. Browsers skip blanks and line breaks within a
 * scheme, so they count for nothing here.
 */
export function isDangerousAddress(url: string): boolean {
  return DANGEROUS.test(url.replace(/[^!-\uffff]/g, ''));
}

export const phoneAddress = (number: string): string => `tel:${number.replace(/[^\d+*#]/g, '')}`;
