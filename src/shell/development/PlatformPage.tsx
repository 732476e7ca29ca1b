/*
 * Draws one row for each entry of PORTS, with a button for each try and a start/stop button where
 * something can be followed or shown. Whatever a try returns, a subscription reports or a view
 * tells ends up as text in the row's single result line, where the latest value replaces the one
 * before.
 */
import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { PORTS, type Port, type Tell } from './platform/ports';

/**
 * An undefined value reads "done", so calls without a result still give a sign. A text of 601
 * characters is cut to 600 with "… (601 characters)" behind it; one of exactly 600 stays whole.
 */
function written(value: unknown): string {
  if (value instanceof Error) return `Failed: ${value.message}`;
  if (value === undefined) return 'done';
  const text = typeof value === 'string' ? value : JSON.stringify(value, null, 1);
  return text.length > 600 ? `${text.slice(0, 600)}… (${text.length} characters)` : text;
}

/**
 * The functions are taken out of the port and called bare, so an entry of PORTS must not rely on
 * `this`.
 */
function Row({ name, tries = {}, follow, View: Shown }: Port) {
  const [result, setResult] = useState('');
  const [open, setOpen] = useState(false);
  const tell: Tell = (value) => setResult(written(value));

  // The function that `follow` returns becomes the effect's cleanup, so pressing stop or leaving
  // the page ends the subscription. `follow` comes from a constant table and keeps its identity,
  // so new results do not subscribe again.
  useEffect(() => (open && follow ? follow((value) => setResult(written(value))) : undefined), [open, follow]);

  const run = async (attempt: () => unknown) => {
    setResult('…');
    try {
      // Awaiting inside the `try` catches both a direct throw and a rejected promise.
      tell(await attempt());
    } catch (error) {
      // Wraps other thrown values, so `written` marks them: a thrown 'busy' shows as "Failed:
      // busy".
      tell(error instanceof Error ? error : new Error(String(error)));
    }
  };

  return (
    <View style={styles.row} testID={`port-${name}`}>
      <View style={styles.head}>
        <Text role="heading" style={styles.name}>
          {name}
        </Text>
        {Object.entries(tries).map(([label, attempt]) => (
          <Button key={label} label={label} onPress={() => void run(attempt)} />
        ))}
        {follow || Shown ? <Button label={open ? 'stop' : 'start'} onPress={() => setOpen(!open)} /> : null}
      </View>
      {open && Shown ? <Shown tell={tell} /> : null}
      {result ? (
        <Text testID={`result-${name}`} style={styles.result}>
          {result}
        </Text>
      ) : null}
    </View>
  );
}

function Button({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Pressable role="button" style={styles.button} onPress={onPress}>
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

/** Tries everything that the device gives to the app, and shows what came back. */
export function PlatformPage() {
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      {PORTS.map((port) => (
        <Row key={port.name} {...port} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#F4F6F5' },
  content: { padding: 12, gap: 8 },
  row: { backgroundColor: '#FFFFFF', borderRadius: 10, padding: 12, gap: 8 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  name: { fontSize: 15, fontWeight: '600', minWidth: 110, flexGrow: 1 },
  button: { backgroundColor: '#0CB950', borderRadius: 6, paddingHorizontal: 10, paddingVertical: 6 },
  label: { color: '#FFFFFF', fontSize: 13, fontWeight: '600' },
  result: { fontFamily: 'monospace', fontSize: 12, color: '#333333' },
});
