import type { ReactNode } from 'react';
import { useFitting } from './fitting';
import { StyledText, type StyledTextProps } from './StyledText';

/** A text of one line that gets smaller where its place is too narrow for it, before anything of it is left out. */
export function FittedText(props: StyledTextProps): ReactNode {
  return <StyledText numberOfLines={1} ellipsizeMode="middle" {...useFitting(props.style)} {...props} />;
}
