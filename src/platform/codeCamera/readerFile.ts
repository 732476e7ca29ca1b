/*
 * Gives the address of the reader's WebAssembly file as bundled with the app.
 */
import { Asset } from 'expo-asset';
import file from 'zxing-wasm/reader/zxing_reader.wasm';

export const address = Asset.fromModule(file).uri;
