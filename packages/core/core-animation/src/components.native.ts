export {default as Animated, useAnimatedProps, useAnimatedStyle} from 'react-native-reanimated';
