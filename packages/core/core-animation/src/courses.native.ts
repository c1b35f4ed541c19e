export {Easing, withSpring, withTiming} from 'react-native-reanimated';
