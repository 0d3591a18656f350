// react-native-svg asks with `require` for the native module that clicks on Android, and never calls it in a browser. For the
// sake of that one `require` the bundler would keep the whole of react-native-web, and run it as a part of the frame.
export default {};
