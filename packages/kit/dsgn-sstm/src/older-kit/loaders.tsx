import {createStyleSheet, EPaddings, ESurfaceLightColor, useStyles, useTheme} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {View} from 'react-native';
import {FooterLoader} from '../loading/list-footers';
import {Spinner} from '../loading/spinner';
import {ESpacings} from '../tokens/older-kit';

export interface LXSpinnerProps {
  size?: number;
  color?: string;
  testID?: string;
}

export const LXSpinner = ({
  size = EPaddings.x12,
  color = ESurfaceLightColor.surfaceAccentBlack,
  testID,
}: LXSpinnerProps) => <Spinner side={size} color={color} testID={testID} />;

export interface LoadingProps {
  testID?: string;
  /** Null removes the translucent white background, which is the default. */
  backgroundColor?: string | null;
  marginTop?: number;
  size?: number;
  color?: string | null;
}

/** Fills its container while the content loads. */
export const Loading = ({
  testID,
  backgroundColor = 'rgba(255, 255, 255, 0.7)',
  marginTop,
  size = ESpacings.s32,
  color,
}: LoadingProps) => {
  const {styles} = useStyles(stylesheet);
  const {surfaceColors} = useTheme();
  return (
    <View style={[styles.box, {marginTop, backgroundColor: backgroundColor ?? undefined}]}>
      <LXSpinner {...testProps(testID)} size={size} color={color ?? surfaceColors.surfaceAccentBlack} />
    </View>
  );
};

export const OlderFooterLoader = ({loading}: {loading?: boolean}) => <FooterLoader isLoading={loading} />;

const stylesheet = createStyleSheet({box: {flex: 1, alignItems: 'center', justifyContent: 'center'}});
