import { CloneScript, isValidString, recordsOf, type AnyRecord } from '../foundation/values';

export interface DetailPage {
  /** "html" opens the address, "expand" the list of agreements. */
  type?: string;
  title?: string;
  url?: string;
  /** Which buttons the page has, with what is special about them. */
  buttons?: { deny?: PageButton; agree?: PageButton };
}

export interface PageButton {
  text?: string;
  textColor?: string;
  backgroundColor?: string;
  /** What a press makes of the agreement. */
  value?: boolean;
  enable?: boolean;
}

export interface Agreement {
  title?: string;
  titleStyle?: object;
  viewStyle?: object;
  boxStyle?: object;
  valueKey?: string;
  mandatory?: boolean;
  detail_page?: DetailPage;
  checked?: boolean;
}

/** How the script data describe what a rider is to agree to. */
export interface AgreementsScript {
  agree_all?: Agreement;
  agreements?: Agreement[];
  agree_button?: { text?: string; buttonColor?: string };
  detail_page_buttons?: { deny?: PageButton; agree?: PageButton };
  /** What the agreements are about. */
  content_url?: string;
}

/** The consent that is sent with a sign-up. */
export interface Consent {
  all?: { agree?: boolean };
  sub_list?: Record<string, { agree?: boolean }>;
}

/** What a rider has ticked. The consent of the caller follows, from the beginning: a box that nobody touched is a "no". */
export class Agreements {
  readonly items: Agreement[];

  constructor(
    { agreements }: AgreementsScript,
    private readonly consent?: Consent,
  ) {
    this.items = recordsOf(CloneScript(agreements));
    for (const item of this.items) this.set(item, item.checked === true);
  }

  set(item: Agreement, checked: boolean): void {
    item.checked = checked;
    const entry = isValidString(item.valueKey) ? this.consent?.sub_list?.[item.valueKey] : undefined;
    if (entry) entry.agree = checked;
  }

  setAll(checked: boolean): void {
    for (const item of this.items) this.set(item, checked);
  }

  find(valueKey: unknown): Agreement | undefined {
    return this.items.find((item) => item.valueKey === valueKey);
  }

  get isAllChecked(): boolean {
    return this.items.length > 0 && this.items.every(({ checked }) => checked);
  }

  /** Nothing that must be agreed to is missing. */
  get isEnough(): boolean {
    return this.items.every(({ mandatory, checked }) => mandatory !== true || checked);
  }

  /** Every agreement by its key, also those that were left out. */
  get result(): Record<string, boolean> {
    const keyed = this.items.filter(({ valueKey }) => isValidString(valueKey));
    return Object.fromEntries(keyed.map(({ valueKey, checked }) => [valueKey, checked === true]));
  }
}

/** A page may ask that one of its buttons be pressable or not. */
export function buttonRequest(message: AnyRecord): { key: string; enable: boolean } | undefined {
  const { buttonKey, enable } = message;
  return isValidString(buttonKey) && enable !== undefined && enable !== null
    ? { key: buttonKey, enable: enable === true }
    : undefined;
}
