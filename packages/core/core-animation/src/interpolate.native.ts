export {interpolate} from 'react-native-reanimated';
