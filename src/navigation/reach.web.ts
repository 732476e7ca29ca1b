import { FocusInto, HoldFocus, ReturnFocus } from '../../OvRNLibrary/src/common/base/focus';

const APP_NAME = document.title;

/** The page on top, and what in it tells its name: its code or its data may still be on their way, and may go again. */
let entered: HTMLElement | undefined;
let name: Element | undefined;
let named = 0;

/** What only screen readers pass over may be the private letter of an icon, and a button tells what it does. */
const NAMELESS =
  '[aria-hidden=true], button, a, [role=button], [role=link], [role=checkbox], [role=radio], [role=switch]';
/** A popup without a title is called by its first words, or by what it shows. */
const FIRST_OF_POPUP = '[dir=auto], img[alt]:not([alt=""]), [role=img][aria-label], [role=region][aria-label]';

/** Screen readers say the name of what they enter, and the browser shows that of a whole page. */
function nameThePage(): void {
  if (!entered?.isConnected || name?.isConnected) return;
  const isPopup = entered.role === 'dialog';
  const spoken = (names: string) =>
    [...entered!.querySelectorAll(names)].find(
      (each) => (each.textContent || each.matches('[alt], [aria-label]')) && !each.closest(NAMELESS),
    );
  name = spoken('[role=heading], h1, h2') ?? (isPopup ? spoken(FIRST_OF_POPUP) : undefined);
  if (!name) return;
  name.id ||= `page-name-${++named}`;
  entered.setAttribute('aria-labelledby', name.id);
  if (!isPopup) document.title = `${name.textContent} – ${APP_NAME}`;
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
