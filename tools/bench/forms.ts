/**
 * Ratios that keep forms quick however many fields they have, taken on the toolkit page.
 */
import type { Page } from '@playwright/test';
import { compareTimes, say } from './shared/compare';
import { openDevelopmentPage } from './shared/openApp';

/* The functions below run in the page, where `window.toolkit` holds every export. */

/** Puts a form of so many text fields into the document, and on the page. Gives the time until its last field is there. */
const openForm = (page: Page, size: number) =>
  page.evaluate(async (count) => {
    const { React, draw, FormFieldScriptView } = (window as any).toolkit;
    const { SetScriptDocument } = (window as any).foundation;
    const keys = Array.from({ length: count }, (_, index) => `f${index}`);
    const datas = keys.map((key) => ({ fields: [{ key, title: key, type: 'TextEditField' }] }));
    const validateInputs = Object.fromEntries(keys.map((key) => [key, false]));
    const form = { formField: { datas, extentionProps: { validateInputs } }, submitButton: { title: 'Send' } };
    SetScriptDocument({ VIEW_SCRIPTS: { ALL_SCRIPTS: { FormFields: { form } } } });
    draw(null);
    while (document.querySelector('[aria-label=f0]')) await new Promise((r) => setTimeout(r));
    const start = performance.now();
    draw(React.createElement(FormFieldScriptView, { scriptKey: 'form' }));
    while (!document.querySelector(`[aria-label=f${count - 1}]`)) await new Promise((r) => setTimeout(r));
    return performance.now() - start;
  }, size);

/** From a key press in the first field until React has drawn it. */
const typeKeys = (page: Page) =>
  page.evaluate(() => {
    const input = document.querySelector<HTMLInputElement>('[aria-label=f0]')!;
    const start = performance.now();
    for (let count = 0; count < 50; count++) {
      // React overlays the input's own property and would take no notice of a text that it has seen there.
      Reflect.set(HTMLInputElement.prototype, 'value', `${input.value}x`, input);
      input.dispatchEvent(new Event('input', { bubbles: true }));
    }
    return performance.now() - start;
  });

/** How often each of two segmented selectors and the form around them are drawn by a press in the first one. */
const pressSegment = (page: Page) =>
  page.evaluate(async () => {
    const { React, draw, FormFieldScriptView, SliderSelectButton } = (window as any).toolkit;
    const { SetScriptDocument } = (window as any).foundation;
    const data = [1, 2].map((id) => ({ id, title: `Choice ${id}` }));
    const props = { selector: { data, selected_id: 1 } };
    const datas = ['x', 'y'].map((key) => ({ fields: [{ key, type: 'SliderSelectButton', props }] }));
    const form = { formField: { datas, extentionProps: { validateInputs: { x: true, y: true } } } };
    SetScriptDocument({ VIEW_SCRIPTS: { ALL_SCRIPTS: { FormFields: { form } } } });
    draw(React.createElement(FormFieldScriptView, { key: 'segments', scriptKey: 'form' }));
    while (document.querySelectorAll('[role=radiogroup]').length < 2) await new Promise((r) => setTimeout(r));
    await new Promise((r) => setTimeout(r, 500));

    const drawn: Record<string, number> = { x: 0, y: 0, form: 0 };
    for (const { prototype } of [FormFieldScriptView, SliderSelectButton]) {
      const render: (this: unknown) => unknown = prototype.render;
      prototype.render = function count(this: any) {
        drawn[this.props.fieldKey ?? 'form']++;
        return render.call(this);
      };
    }
    document.querySelectorAll<HTMLElement>('[role=radio]')[1].click();
    await new Promise((r) => setTimeout(r, 500));
    return drawn;
  });

async function main(): Promise<void> {
  const { page, close } = await openDevelopmentPage('toolkit=none', 'toolkit');
  const typeIn = (size: number) => async () => {
    await openForm(page, size);
    return typeKeys(page);
  };
  await compareTimes('50 keys in a form of 40 fields beside one of 4', 1.5, typeIn(40), typeIn(4));
  const open = (size: number) => () => openForm(page, size);
  await compareTimes('Opening a form of 40 fields beside one of 20', 2.5, open(40), open(20));
  const { x, y, form } = await pressSegment(page);
  say(x > 0 && y + form === 0, `A press in a segmented selector draws it ${x} times, others ${y + form}`);
  await close();
}

void main();
