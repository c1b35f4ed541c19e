export {Easing, interpolate, withSpring, withTiming} from 'react-native-reanimated';
