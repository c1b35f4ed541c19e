import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {TutorialVariant} from '../ids';
import {t} from '../texts';

type Props = {
  readonly variant: TutorialVariant;
  readonly onMainButtonPress: () => void;
  readonly onSecondaryButtonPress: () => void;
};

export const ControlsByVariant = ({variant, onMainButtonPress, onSecondaryButtonPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const place = variant === 'checkout' ? 'checkout' : 'default';
  return (
    <View style={styles.buttons}>
      <ButtonDefault
        size="xl"
        title={{text: t(`${place}.buttonsTitles.main`), style: 'semibold'}}
        onPress={onMainButtonPress}
        prefixTestID="MainButton"
      />
      {variant === 'default_pickup_unavailable' ? null : (
        <ButtonDefault
          size="xl"
          buttonStyle="secondary"
          title={{text: t(`${place}.buttonsTitles.secondary`), style: 'semibold'}}
          onPress={onSecondaryButtonPress}
          prefixTestID="SecondaryButton"
        />
      )}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  buttons: {gap: paddings.x4, paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
}));
