/*
 * Checks the narrow gap in which a screen's code arrives after its first drawing but before React
 * has subscribed to the arrival. The page must still show.
 */
import { waitFor } from '@testing-library/react-native';
import { useLayoutEffect } from 'react';
import { Text } from 'react-native';
import { create } from 'react-test-renderer';
import { FetchScreensAhead, whenOpened } from './whenOpened';

const Page = () => <Text>Page</Text>;

test('a page shows whose code arrives in the moment in which it is first drawn', async () => {
  // With `act` there is no moment between a drawing and what follows it.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  let arrive = (_: { Page: typeof Page }) => {};
  const Opened = whenOpened('Page', () => new Promise<{ Page: typeof Page }>((resolve) => (arrive = resolve)));
  // Calls the loader at once, so `arrive` already holds the promise's resolver when the drawing
  // starts.
  void FetchScreensAhead();
  function Arrival() {
    // Layout effects run right after the first drawing is committed, which places the arrival in
    // that gap.
    useLayoutEffect(() => arrive({ Page }), []);
    return null;
  }
  const screen = create(
    <>
      <Opened />
      <Arrival />
    </>,
  );
  await waitFor(() => expect(JSON.stringify(screen.toJSON())).toContain('Page'));
});
