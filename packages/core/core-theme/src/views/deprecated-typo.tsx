import {memo, useMemo} from 'react';
import {Text, type TextProps, type TextStyle} from 'react-native';
import {useTheme} from '../older-theme';

/** A text view of the older design: its own style stands over this one, and this one over the theme's colour. */
export const createDeprecatedTypo = (base: TextStyle) =>
  memo<TextProps>(({style, ...props}) => {
    const {textColors} = useTheme();
    const merged = useMemo(() => [{color: textColors.textPrimary}, base, style], [textColors, style]);
    return <Text {...props} style={merged} />;
  });
