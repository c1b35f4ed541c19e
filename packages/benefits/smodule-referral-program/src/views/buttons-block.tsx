import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {readonly onInvitePress: () => void; readonly onTermsPress: () => void};

/** With a larger font, the buttons don't fit side by side. */
const MAX_SCALE_FOR_ROW = 1.2;

export const ButtonsBlock = ({onInvitePress, onTermsPress}: Props) => {
  const {styles} = useStyles(stylesheet, {isStacked: getFontScale() > MAX_SCALE_FOR_ROW});
  return (
    <View style={styles.row}>
      <View style={styles.button}>
        <ButtonDefault
          size="xl"
          buttonStyle="secondary"
          title={t('redesign.termsButton')}
          accessibilityLabel={t('redesign.accessibility.termsButton')}
          onPress={onTermsPress}
        />
      </View>
      <View style={styles.button}>
        <ButtonDefault
          size="xl"
          title={t('redesign.inviteButton')}
          accessibilityLabel={t('redesign.accessibility.inviteButton')}
          onPress={onInvitePress}
        />
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  row: {
    alignSelf: 'stretch',
    gap: paddings.x4,
    variants: {isStacked: {true: {flexDirection: 'column-reverse'}, false: {flexDirection: 'row'}}},
  },
  button: {variants: {isStacked: {true: {}, false: {flex: 1}}}},
}));
