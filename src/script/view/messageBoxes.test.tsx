/*
 * Runs ShowResultMessageBox in the real navigator, with a page under the box, to prove that a "go
 * back" chosen in the box closes that page.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { FillToolkitHost, type Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SetAppFunction } from '../../foundation/appFunctions';
import { AppNavigator } from '../../navigation/AppNavigator';
import { GetCurNavigation, GetLastRouteName, NavigationGoBack, SetRootNavigation } from '../../navigation/registry';
import { toolkitEntries } from '../../navigation/toolkitEntries';
import { ShowStackViewer } from '../../navigation/viewers';
import { ShowResultMessageBox } from './messageBoxes';

function Main({ navigation }: { navigation: Navigation }) {
  // The state initializer runs once, in the first render, so the navigation is registered before
  // the test opens a page.
  useState(() => SetRootNavigation(navigation));
  return null;
}

test('"Go to check" leaves the page below the box, not only the box', async () => {
  jest.useFakeTimers();
  const pass = () => act(() => jest.advanceTimersByTimeAsync(1_000));
  FillToolkitHost(toolkitEntries);
  // Whatever the action, it goes back exactly one page.
  SetAppFunction('HandleExternalAction', () => NavigationGoBack());
  render(<AppNavigator first="Main" Screen={Main} />);
  act(() => void ShowStackViewer({ Screen: () => <Text>Coupons</Text>, title: 'My coupons' }));
  await pass();
  act(() => {
    ShowResultMessageBox(GetCurNavigation(), { rightButtonText: 'Go to check', rightAction: { action: 'GO_BACK' } });
  });
  await pass();
  expect(GetLastRouteName()).toBe('MessageBox');
  fireEvent.press(screen.getByText('Go to check'));
  await pass();
  await pass();
  // Two pages lay above Main. Had the step back been spent on the box, the coupons page would
  // still be on top.
  expect(GetLastRouteName()).toBe('Main');
  jest.useRealTimers();
});
