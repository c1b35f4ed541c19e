import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

export type CounterProps = {
  readonly quantityLabel: string;
  /** The quantity for screen readers, in words. */
  readonly quantityLabelFull: string;
  readonly onMinusPress: () => void;
  readonly testID?: string | undefined;
};

const HEIGHT = 32;
const ICON_SIZE = 12;

/** The quantity of the gift. An order can't have more than one, so there is no plus button. */
export const Counter = memo(({quantityLabel, quantityLabelFull, onMinusPress, testID}: CounterProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.counter}>
      <PressArea
        aria-label={t('accessibility.general.minusBtn')}
        testID={combineTestID(testID, 'Minus')}
        onPress={onMinusPress}
        drawnHeight={HEIGHT}
        style={styles.minus}
      >
        <Icon name={IconNames.lineMinus12} size={ICON_SIZE} />
      </PressArea>
      <Typography.BodySBold numberOfLines={1} maxFontSizeMultiplier={1.2} aria-label={quantityLabelFull}>
        {quantityLabel}
      </Typography.BodySBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface}}) => ({
  counter: {
    ...components.rowAI,
    height: HEIGHT,
    paddingRight: paddings.x6,
    borderRadius: roundings.Rounded,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  minus: {justifyContent: 'center', height: HEIGHT, paddingHorizontal: paddings.x5},
}));
