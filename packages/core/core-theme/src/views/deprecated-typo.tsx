import {memo, useMemo} from 'react';
import {Text, type TextProps, type TextStyle} from 'react-native';
import {useTheme} from '../older-theme';

/**
 * Creates a text component of the older design. Its `style` prop overrides `base`, which overrides the
 * theme's colour.
 */
export const createDeprecatedTypo = (base: TextStyle) =>
  memo<TextProps>(({style, ...props}) => {
    const {textColors} = useTheme();
    const merged = useMemo(() => [{color: textColors.textPrimary}, base, style], [textColors, style]);
    return <Text {...props} style={merged} />;
  });
