/*
 * Checks which consent showTerms hands over, and that it hands over none when the sheet closes
 * without agreement. The action sheet is mocked: the tests take the arguments it was opened with
 * and play the sheet themselves.
 */
import type { ReactElement } from 'react';
import { ShowActionSheet } from '../../../OvRNLibrary/src/common/popups/actionSheet';
import { Agreements } from '../../forms/agreements';
import { showTerms, type Consent } from './terms';

jest.mock('../../../OvRNLibrary/src/common/popups/actionSheet');
jest.mock('../../../OvRNLibrary/src/common/overlays/indicator');

type Sheet = {
  child: ReactElement<{ notifications: Consent; closeFn: (values?: object) => void }>;
  onClosed: () => void;
};

/** Opens the terms, ticks boxes as the sheet does, and gives what its owner hears. */
function afterTerms(ticked: Record<string, boolean>, leave: (sheet: Sheet) => void): Consent | undefined {
  const onAgreed = jest.fn();
  showTerms(undefined, onAgreed);
  const sheet = jest.mocked(ShowActionSheet).mock.lastCall![0] as unknown as Sheet;
  const agreements = Object.keys(ticked).map((valueKey) => ({ valueKey }));
  // Works on the very object that showTerms put into the sheet's props, so ticking a box changes
  // the consent that closeFn copies later.
  const terms = new Agreements({ agreements }, sheet.child.props.notifications);
  for (const item of terms.items) terms.set(item, ticked[item.valueKey!]);
  leave(sheet);
  return onAgreed.mock.lastCall?.[0];
}

const agree = ({ child, onClosed }: Sheet) => {
  child.props.closeFn({ service_policy: true });
  // A back press in this moment closes the sheet without a result.
  onClosed();
};

// showTerms calls the returned function inside closeFn, so the mock has to give one.
beforeEach(() => jest.mocked(ShowActionSheet).mockReturnValue(() => {}));

test.each([
  ['advertising was ticked', { service_policy: true, marketing_push: true }, true],
  ['advertising was left out', { service_policy: true, marketing_push: false }, false],
  ['the sheet has no such box', { service_policy: true }, false],
])('the consent of a new rider when %s', (_, ticked, marketing) => {
  expect(afterTerms(ticked, agree)).toEqual({
    all: { agree: true },
    sub_list: { marketing_push: { agree: marketing } },
  });
});

// The box is ticked here, yet onAgreed is never called, so there is no last call to read.
test('a sheet that is closed without agreeing leads nowhere', () => {
  expect(afterTerms({ marketing_push: true }, ({ onClosed }) => onClosed())).toBeUndefined();
});
