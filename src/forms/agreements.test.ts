import { Agreements, buttonRequest, type Consent } from './agreements';

const terms = [
  { valueKey: 'service_policy', mandatory: true },
  { valueKey: 'marketing_push', mandatory: false },
];

test('what nobody ticked is not agreed to, in the answer and in the consent of the sign-up', () => {
  const consent: Consent = { all: { agree: true }, sub_list: { marketing_push: { agree: true } } };
  const agreements = new Agreements({ agreements: terms }, consent);
  const state = () => [agreements.isEnough, agreements.isAllChecked, consent.sub_list?.marketing_push.agree];
  expect(state()).toEqual([false, false, false]);

  agreements.set(agreements.items[0], true);
  expect(state()).toEqual([true, false, false]);
  expect(agreements.result).toEqual({ service_policy: true, marketing_push: false });

  agreements.setAll(true);
  expect(state()).toEqual([true, true, true]);
  agreements.set(agreements.items[1], false);
  expect(state()).toEqual([true, false, false]);
  // The script is the document's own.
  expect(terms[0]).not.toHaveProperty('checked');

  const nothing = new Agreements({});
  expect([nothing.isEnough, nothing.isAllChecked, nothing.result]).toEqual([true, false, {}]);
});

test('a page wakes a button only by a whole message', () => {
  const request = { buttonKey: 'agree', enable: true };
  expect(buttonRequest(request)).toEqual({ key: 'agree', enable: true });
  expect(buttonRequest({ ...request, enable: false })).toEqual({ key: 'agree', enable: false });
  for (const message of [{ enable: true }, { buttonKey: 'agree' }, { buttonKey: '', enable: true }]) {
    expect(buttonRequest(message)).toBeUndefined();
  }
});
