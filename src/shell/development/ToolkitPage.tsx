/*
 * Shows the toolkit's widget families below each other, all of them or one chosen by name, with a
 * strip of logged events at the bottom. The console gets the toolkit's exports together with React
 * and `draw`, so an element made there appears above the families. The address sets the first
 * choice and the row of names changes it afterwards.
 */
import * as React from 'react';
import { useEffect, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { LoadCustomIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { SetGlobalFontFamily } from '../../../OvRNLibrary/src/common/text/OvText';
import GLYPHS from '../../res/glyphs/kivoterCodes.json';
import { AppLayers } from './toolkit/AppLayers';
import { clearEvents, listEvents, logEvent, useEvents } from './toolkit/events';
import { exportedByName } from './toolkit/exported';
import { FAMILIES } from './toolkit/families';

/**
 * Only `draw` has a known type; the exports stay `unknown` because they are collected by name at
 * run time.
 */
type Toolkit = Record<string, unknown> & { draw: (element: ReactNode) => void };

// As the app's root does it.
LoadCustomIcon(GLYPHS);
SetGlobalFontFamily('Pretendard');

/**
 * Both an address without the key and a bare `?toolkit` give the empty string, which stands for
 * all families.
 */
const asked = () => new URLSearchParams(globalThis.location?.search ?? '').get('toolkit') ?? '';

/** Shows every widget of the toolkit. In a browser `window.toolkit` tries anything else with any props. */
export function ToolkitPage() {
  const [drawn, setDrawn] = useState<ReactNode>(null);
  const [chosen, setChosen] = useState(asked);
  // A name that matches no family leaves this list empty, while the drawn element and the events
  // still show.
  const shown = FAMILIES.filter((family) => !chosen || family.name === chosen);

  useEffect(() => {
    // Copies property descriptors where a spread would copy values, so an export defined by a
    // getter is not read until someone asks for it. The exports are defined last and replace a
    // helper of the same name.
    const toolkit = Object.defineProperties(
      { React, draw: setDrawn, logEvent, listEvents, clearEvents },
      Object.getOwnPropertyDescriptors(exportedByName()),
    ) as unknown as Toolkit;
    (globalThis as { toolkit?: Toolkit }).toolkit = toolkit;
  }, []);

  // The empty name at the head of the row is labelled "all" and clears the choice. With `handled`,
  // a widget's button reacts to the first tap even while the keyboard is open.
  return (
    <AppLayers>
      <View style={styles.page}>
        <ScrollView horizontal style={styles.names} contentContainerStyle={styles.nameList}>
          {['', ...FAMILIES.map(({ name }) => name)].map((name) => (
            <Text key={name} role="button" style={styles.name} onPress={() => setChosen(name)}>
              {name || 'all'}
            </Text>
          ))}
        </ScrollView>
        <ScrollView style={styles.page} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          <View testID="drawn">{drawn}</View>
          {shown.map(({ name, Page }) => (
            <View key={name} testID={`family-${name}`}>
              <Text role="heading" style={styles.heading}>
                {name}
              </Text>
              <Page />
            </View>
          ))}
        </ScrollView>
        <EventList />
      </View>
    </AppLayers>
  );
}

/**
 * The events are read here and not in ToolkitPage, so a new event does not make that page render
 * its widgets again. Equal events can repeat, hence the `id` as key.
 */
function EventList() {
  const events = useEvents();
  return (
    <ScrollView style={styles.events} testID="events">
      {events.map(({ id, name, values }) => (
        <Text key={id} style={styles.event}>
          {name}({values})
        </Text>
      ))}
    </ScrollView>
  );
}

/**
 * The event strip has a fixed height and no growth, so a long log scrolls inside it and doesn't
 * push the widgets away.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#ffffff' },
  names: { flexGrow: 0, borderBottomWidth: 1, borderBottomColor: '#00000022' },
  nameList: { paddingHorizontal: 8 },
  name: { padding: 10, color: '#00A843', fontSize: 14, fontFamily: 'Pretendard' },
  content: { padding: 16, paddingBottom: 60 },
  heading: { fontSize: 22, fontWeight: '700', marginTop: 16, fontFamily: 'Pretendard' },
  events: { flexGrow: 0, height: 90, backgroundColor: '#262F4A', padding: 6 },
  event: { color: '#ffffff', fontSize: 12, fontFamily: 'Pretendard' },
});
