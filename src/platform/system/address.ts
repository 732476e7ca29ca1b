const DANGEROUS = /^(?:javascript|data|file|content|blob|vbscript|filesystem|view-source):/i;

const SCHEME = /^[a-z][a-z\d+.-]*:/i;

/**
 * Addresses that would run a text as a program or read files of the device, and those without a scheme, which would take a
 * browser from the app's own page to another. Browsers skip blanks and line breaks within a scheme, so they count for
 * nothing here.
 */
export function isDangerousAddress(url: string): boolean {
  const address = url.replace(/[^!-\uffff]/g, '');
  return DANGEROUS.test(address) || !SCHEME.test(address);
}

export const phoneAddress = (number: string): string => `tel:${number.replace(/[^\d+*#]/g, '')}`;
