import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {Icon} from '../icons/icon';
import {type IconName, IconNames} from '../icons/names';
import {PressArea, type PressAreaProps} from '../pressing/press-area';
import {Typography} from '../text/typography';

export interface ArrowBannerCustomProps extends Omit<PressAreaProps, 'children' | 'style'> {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A pressable card with an arrow, any content and any colour. */
export const ArrowBannerCustom = ({children, style, ...press}: ArrowBannerCustomProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      role="button"
      {...press}
      style={({pressed}) => [styles.banner, style, pressed && styles.pressed]}
    >
      <View style={styles.content}>{children}</View>
      <Icon name={IconNames.chevronsChevronRight16} size={16} />
    </PressArea>
  );
};

export interface ArrowBannerProps extends Omit<ArrowBannerCustomProps, 'children'> {
  title: string;
  description?: string;
  icon?: IconName;
}

export const ArrowBanner = ({title, description, icon, ...banner}: ArrowBannerProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <ArrowBannerCustom {...banner}>
      {icon ? <Icon name={icon} /> : null}
      <View style={styles.words}>
        <Typography.BodyMBold>{title}</Typography.BodyMBold>
        {description ? <Typography.BodyM style={styles.quiet}>{description}</Typography.BodyM> : null}
      </View>
    </ArrowBannerCustom>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  banner: {
    ...components.rowAI,
    gap: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  pressed: {opacity: 0.6},
  content: {...components.rowAI, flex: 1, gap: paddings.x4},
  words: {flex: 1},
  quiet: {color: colors.text.textSecondary},
}));
