import {createStyleSheet, type Theme, useStyles} from '@lmco/core-theme';
import {combineTestID, IS_IOS_AUTOTESTS} from '@lmco/utils-views';
import {memo, type PropsWithChildren, useMemo} from 'react';
import {View} from 'react-native';
import {type ShadowPreset, useShadowStyle} from '../tokens/shadows';
import {ButtonDefault, type ButtonDefaultProps} from './button-default';

const bannerTokens = {
  red: 'bannersDefaultBannerRed',
  green: 'bannersDefaultBannerGreen',
  gold: 'bannersDefaultBannerGold',
  malachite: 'bannersDefaultBannerMalachite',
  blue: 'bannersDefaultBannerBlue',
} as const;

/** The name of a banner background, or any colour. */
export type BannerBackground = 'default' | 'white' | keyof typeof bannerTokens | (string & {});

export const useBackgroundColorStyle = (
  background: BannerBackground | undefined,
  surface: Theme['colors']['surface'],
  banner: Theme['colors']['banner'],
) =>
  useMemo(() => {
    if (!background || background === 'default') return {backgroundColor: surface.surfaceSolidSecondary};
    if (background === 'white') return {backgroundColor: surface.surfacePrimary};
    return {
      backgroundColor: Object.hasOwn(bannerTokens, background)
        ? banner[bannerTokens[background as keyof typeof bannerTokens]]
        : background,
    };
  }, [background, surface, banner]);

const SOFT_SMALL: ShadowPreset = {};
const ACTIVATE = [{name: 'activate'}];

export interface ButtonBannerCustomProps extends PropsWithChildren {
  backgroundStyle?: BannerBackground;
  shadow?: ShadowPreset;
  borderRadius?: number;
  button: ButtonDefaultProps;
  onClick?: () => void;
  prefixTestID?: string;
}

/** A banner with any content and one button below it. */
export const ButtonBannerCustom = memo<ButtonBannerCustomProps>(
  ({backgroundStyle, shadow = SOFT_SMALL, borderRadius, button, onClick, prefixTestID, children}) => {
    const {styles, theme} = useStyles(stylesheet);
    const {surface, banner} = theme.colors;
    const backgroundColorStyle = useBackgroundColorStyle(backgroundStyle, surface, banner);
    const shadowStyle = useShadowStyle(shadow);
    const testID = combineTestID(prefixTestID, 'ButtonBanner');
    return (
      <View
        testID={testID}
        accessible={!IS_IOS_AUTOTESTS}
        accessibilityRole="summary"
        // Screen readers read the banner as one element, so it must also be pressable as one.
        accessibilityActions={ACTIVATE}
        onAccessibilityAction={() => onClick?.()}
        onAccessibilityTap={() => onClick?.()}
        style={[
          styles.container,
          borderRadius === undefined ? undefined : {borderRadius},
          backgroundColorStyle,
          shadowStyle,
        ]}
      >
        {children}
        <ButtonDefault {...button} prefixTestID={testID} onPress={onClick} />
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({paddings, roundings}) => ({
  container: {padding: paddings.x8, gap: paddings.x6, borderRadius: roundings.x10},
}));
