import {noop} from '@lmco/core-utils';
import {Colors, ERounding, ESize, ESpacings} from '@lmco/dsgn-sstm';
import {ChipsTitle, PressArea} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {LinearGradient} from 'expo-linear-gradient';
import {memo, type ReactNode, type Ref} from 'react';
import {StyleSheet, View} from 'react-native';

export const START_POINT = {x: 0, y: 0.5};
export const END_POINT = {x: 1, y: 0.5};
export const DEFAULT_COLORS = [Colors.surfaceAccent, Colors.surfaceAccent] as const;
export const LOCATIONS = [0.0911, 0.9951] as const;

type CommonChipProps = {
  readonly title: string;
  readonly isActive?: boolean;
  readonly colors?: readonly [string, string];
  readonly locations?: readonly [number, number];
  readonly index: number;
  readonly width?: number;
  readonly height?: number;
};

type PillProps = Omit<CommonChipProps, 'title' | 'index'> & {
  readonly ref?: Ref<View> | undefined;
  readonly margin?: number;
  readonly onPress: () => void;
  readonly testID?: string | undefined;
  readonly children: ReactNode;
};

/** The selected chip has a gradient and can't be pressed. */
const Pill = ({
  ref,
  isActive = false,
  colors = DEFAULT_COLORS,
  locations = LOCATIONS,
  width,
  height = ESize.s28,
  margin,
  onPress,
  testID,
  children,
}: PillProps) => (
  <View ref={ref} style={[styles.box, {width, height, margin}]} testID={testID}>
    {isActive ? (
      <LinearGradient
        colors={colors}
        locations={locations}
        start={START_POINT}
        end={END_POINT}
        style={styles.filled}
      >
        {children}
      </LinearGradient>
    ) : (
      <PressArea
        drawnHeight={height}
        onPress={onPress}
        android_ripple={{borderless: true}}
        style={styles.filled}
      >
        {children}
      </PressArea>
    )}
  </View>
);

export type ChipsTabViewDeliveryTypeProps = CommonChipProps & {
  readonly ref?: Ref<View>;
  readonly onPress?: (index: number, code: string) => void;
  /** Shows the icon of express delivery. */
  readonly icon?: boolean;
  /** A chip without a code can't be selected. */
  readonly code?: string;
  readonly testID?: string;
};

export const ChipsTabViewDeliveryType = memo(
  ({title, onPress = noop, index, icon, code, testID, ...pill}: ChipsTabViewDeliveryTypeProps) => (
    <Pill
      {...pill}
      onPress={() => code && onPress(index, code)}
      testID={combineTestID(testID, 'DeliveryTypeTab')}
    >
      <ChipsTitle title={title} isActive={pill.isActive} icon={icon} />
    </Pill>
  ),
);

export type ChipsTabViewPressableWithGradientProps = CommonChipProps & {
  readonly onPress: (index: number) => void;
};

export const ChipsTabViewPressableWithGradient = memo(
  ({title, onPress, index, ...pill}: ChipsTabViewPressableWithGradientProps) => (
    <Pill {...pill} margin={ESpacings.s2} onPress={() => onPress(index)}>
      <ChipsTitle title={title} isActive={pill.isActive} />
    </Pill>
  ),
);

const styles = StyleSheet.create({
  box: {justifyContent: 'center', overflow: 'hidden', borderRadius: ERounding.r100},
  filled: {
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ERounding.r100,
  },
});
