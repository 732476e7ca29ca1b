import type { AnyRecord } from '../foundation/values';
import * as registry from '../script/engine/registry';
import { ShowFormFieldScriptStack } from './openers';

jest.mock('../script/engine/scripts', () => ({
  GetScript: (_section: string, key: string) => (key === 'licenseOfNowhere' ? {} : { formField: [] }),
}));

test('a form opens once, and again after it has gone or could not open', () => {
  const pages: AnyRecord[] = [];
  jest.spyOn(registry, 'ExcuteNavigateAction').mockImplementation(({ navigateAction }) => {
    pages.push(navigateAction.props);
    return undefined;
  });
  const open = (formFieldScriptKey?: string) => {
    ShowFormFieldScriptStack({
      formFieldScriptKey,
      formFieldProps: { onSubmit: 1 },
      navigationProps: { title: 'Card' },
    });
    return pages.length;
  };
  // The first one never comes to the screen.
  expect([open('card'), open('card')]).toEqual([1, 2]);
  expect(pages[1]).toMatchObject({ title: 'Card', properties: { scriptKey: 'card', onSubmit: 1 } });

  pages[1].componentDidMountFn();
  expect([open('card'), open('license'), open('licenseOfNowhere'), open()]).toEqual([2, 3, 3, 3]);
  // One that replaced it keeps its place when the older one leaves.
  pages[2].componentDidMountFn();
  pages[1].componentWillUnmountFn();
  expect([open('license'), open('card')]).toEqual([3, 4]);
  pages[2].componentWillUnmountFn();
  expect(open('license')).toBe(5);
});
