/** The sections of a report: each has a title, a value, a rule for it and a piece of the screen that can be redrawn. */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';

export type ReportFormField<T = any> = {
  title?: string;
  value?: T;
  isValid: (value: T) => boolean;
  reference?: { forceUpdate: () => void } | null;
};

export type AllFields = Record<string, ReportFormField>;

type Section = { allFields: AllFields; key: string };

export const getTitle = ({ allFields, key }: Section): string | undefined => allFields[key]?.title;

export const getValue = <T = any,>({ allFields, key }: Section): T | undefined => allFields[key]?.value;

export function updateReference({ allFields, key }: Section): void {
  allFields[key]?.reference?.forceUpdate();
}

/** A list that was changed in place counts as the same value: force the redraw then. */
export function setValue({
  allFields,
  key,
  value,
  forceUpdate = false,
}: Section & { value: unknown; forceUpdate?: boolean }): boolean {
  const field = allFields[key];
  const isNew = field !== undefined && field.value !== value;
  if (isNew) field.value = value;
  if (isNew || forceUpdate) updateReference({ allFields, key });
  return isNew;
}

export function setReference({ allFields, key, reference }: Section & Pick<ReportFormField, 'reference'>): void {
  const field = allFields[key];
  if (field) field.reference = reference;
}

export function isValidForKey({ allFields, key }: Section): boolean {
  const field = allFields[key];
  return field !== undefined && field.isValid(field.value);
}

export const renderSectionTitle = (title: string | undefined, accessory?: ReactNode): ReactNode => (
  <View style={styles.line}>
    <StyledText style={[styles.title, { fontSize: ScaleSize(16), lineHeight: ScaleSize(24) }]}>
      {title ?? ''}
    </StyledText>
    {accessory && <View style={styles.accessory}>{accessory}</View>}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 12 },
  // Higher than the line, which must not move what lies below when it comes.
  accessory: { marginVertical: -8 },
  title: { flex: 1, color: APP_COLOR.appText, ...systemWeights.medium },
});
