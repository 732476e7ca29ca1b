/*
 * Draws StyledText with children of mixed kinds and compares the words that remain, without markup
 * or parts that cannot be drawn.
 */
import { render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { StyledText } from './StyledText';

test.each<[string, ReactNode, string]>([
  ['texts and numbers side by side', ['[@W=bold~', 3, ' km]', undefined, ' away'], '3 km away'],
  ['an element between texts', ['[@C=red~Go] ', <Text key="now">now</Text>, ' [@C=red~or never]'], 'Go now or never'],
  ['a record that a message of the server held', { message: 'x' } as unknown as ReactNode, ''],
  ['nothing', undefined, ''],
])('draws %s', (_, children, text) => {
  render(<StyledText testID="text">{children}</StyledText>);
  expect(screen.getByTestId('text')).toHaveTextContent(text);
});
