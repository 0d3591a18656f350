// What `react-native` means in the browser. react-native-svg 15.16 asks for a native module while it loads, which
// react-native-web does not offer; the empty one below is never called on the web.
export * from 'react-native-web';
export const TurboModuleRegistry = { get: () => null, getEnforcing: () => ({}) };
