import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

/** One widget on the toolkit page, under a line that says what it shows. */
export function Example({ title, children }: { title: string; children?: ReactNode }) {
  return (
    <View style={styles.example} testID={title}>
      <Text style={styles.title}>{title}</Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  example: { paddingVertical: 10, borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: '#00000022' },
  title: { fontSize: 12, color: '#777777', marginBottom: 6, fontFamily: 'Pretendard' },
});
