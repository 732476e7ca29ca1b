import { FocusInto, HoldFocus, ReturnFocus } from '../../OvRNLibrary/src/common/base/focus';

const APP_NAME = document.title;

/** The page on top, and what in it tells its name: its code or its data may still be on their way, and may go again. */
let entered: HTMLElement | undefined;
let name: Element | undefined;
let named = 0;

const HIDDEN = '[aria-hidden=true]';
/** What a button says is what it does, and the name of a popup only where there is nothing else. */
const CONTROLS = 'button, a, [role=button], [role=link], [role=checkbox], [role=radio], [role=switch]';
/** A popup without a title is called by its first words, or by what it shows. */
const WORDS = '[dir=auto]';
const FIRST_OF_POPUP = `${WORDS}, img[alt]:not([alt=""]), [role=img][aria-label], [role=region][aria-label]`;

/** Screen readers say the name of what they enter, and the browser shows that of a whole page. */
function nameThePage(): void {
  if (!entered?.isConnected || name?.isConnected) return;
  const isPopup = entered.role === 'dialog';
  // A hidden text names nothing: it may be the private letter of an icon.
  const spoken = (names: string, outside: string) =>
    [...entered!.querySelectorAll(names)].find(
      (each) => (each.textContent || each.matches('[alt], [aria-label]')) && !each.closest(`${HIDDEN}, ${outside}`),
    );
  name = spoken('[role=heading], h1, h2', HIDDEN) ?? (isPopup ? spoken(FIRST_OF_POPUP, CONTROLS) : undefined);
  const shown = name ?? (isPopup ? spoken(WORDS, HIDDEN) : undefined);
  if (!shown) return;
  shown.id ||= `page-name-${++named}`;
  entered.setAttribute('aria-labelledby', shown.id);
  if (!isPopup) document.title = `${shown.textContent} – ${APP_NAME}`;
}

/**
 * The library marks covered pages as hidden, but the Tab key still gets there. `inert` keeps it out.
 */
export function keepCoveredPagesOutOfReach(view: unknown): () => void {
  const root = view as HTMLElement;
  let covered = new Set<HTMLElement>();
  const mirror = () => {
    // Texts among them, such as icons, hold nothing to press. What has no role is there for fingers.
    const covers = '[aria-hidden=true]:not([dir], [role=none], [role=presentation])';
    const hidden = new Set(root.querySelectorAll<HTMLElement>(covers));
    for (const page of covered) if (!hidden.has(page)) page.inert = false;
    for (const page of hidden) {
      if (covered.has(page)) continue;
      HoldFocus(page);
      page.inert = true;
    }
    covered = hidden;
    nameThePage();
    ReturnFocus();
  };
  const observer = new MutationObserver(mirror);
  observer.observe(root, { subtree: true, childList: true, attributeFilter: ['aria-hidden'] });
  mirror();
  return () => observer.disconnect();
}

/** Called when a page comes to the top. */
export function enterPage(view: unknown): void {
  const page = view as HTMLElement | null;
  if (!page) return;
  if (page.role !== 'dialog') document.title = APP_NAME;
  // Its name may have changed, too.
  entered = page;
  name = undefined;
  nameThePage();
  FocusInto(page);
}
