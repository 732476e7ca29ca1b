import { StyleSheet, Text, View } from 'react-native';

export function FirstPage() {
  return (
    <View style={styles.page}>
      <Text style={styles.name}>Kivo</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#0CB950' },
  name: { color: '#ffffff', fontSize: 40, fontWeight: '700' },
});
