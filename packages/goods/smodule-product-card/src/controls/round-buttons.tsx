import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, motion} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {ROUND_BUTTON_DIAMETER, ROUND_BUTTONS_ANIMATION_DURATION} from '../measures';
import {t} from '../texts';

const Appearing = motion.makeAppearing(
  {opacity: 0, transform: [{scale: 0.6}]},
  ROUND_BUTTONS_ANIMATION_DURATION,
);

type Props = {
  readonly isAdded: boolean;
  readonly onPlusPress?: () => void;
  readonly onMinusPress?: () => void;
};

/** Add, and once it is in the cart, remove: for a picture without a pill under it. */
export const RoundButtons = memo(({isAdded, onPlusPress, onMinusPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      {isAdded ? (
        <Appearing>
          <ButtonRound
            icon={IconNames.lineMinus16}
            style="secondary"
            accessibilityLabel={t('minus')}
            onPress={onMinusPress}
          />
        </Appearing>
      ) : null}
      <ButtonRound
        icon={IconNames.linePlus16}
        style="primary"
        accessibilityLabel={t('plus')}
        onPress={onPlusPress}
        containerStyle={styles.end}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({components}) => ({
  row: {...components.rowAISB, height: ROUND_BUTTON_DIAMETER},
  end: {marginLeft: 'auto'},
}));
