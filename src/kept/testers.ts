/** What is known of a tester's account; the key is the phone number as the account record writes it. */
export interface Tester {
  description: string;
  useDevLog?: boolean;
}

// Both come from the installation, never from the source.
export const LOCAL_TEST_USER_LIST: string[] = [];
export const LOCAL_TEST_USER_DATA: Record<string, Tester> = {};
