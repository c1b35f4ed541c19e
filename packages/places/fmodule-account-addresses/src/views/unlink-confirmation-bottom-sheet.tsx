import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomSheet, ButtonDefault, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly isVisible: boolean;
  readonly onClose: () => void;
  readonly onConfirm: () => void;
};

/** Asks for confirmation before an address is removed from the group's other services. */
export const UnlinkConfirmationBottomSheet = ({isVisible, onClose, onConfirm}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <BottomSheet isVisible={isVisible} onCloseCallback={onClose} testID="UnlinkConfirmation">
      <View style={styles.content}>
        <Typography.H4Bold accessibilityRole="header" style={styles.text}>
          {t('shared.unlinkTitle')}
        </Typography.H4Bold>
        <Typography.BodyM style={[styles.text, styles.description]}>{t('shared.unlink')}</Typography.BodyM>
        <View style={styles.buttons}>
          <View style={styles.button}>
            <ButtonDefault
              size="xl"
              buttonStyle="secondary"
              title={t('shared.unlinkCancel')}
              onPress={onClose}
            />
          </View>
          <View style={styles.button}>
            <ButtonDefault
              size="xl"
              buttonStyle="negative"
              title={t('shared.unlinkConfirm')}
              onPress={onConfirm}
            />
          </View>
        </View>
      </View>
    </BottomSheet>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  content: {padding: paddings.x8},
  text: {textAlign: 'center'},
  description: {marginTop: paddings.x4, color: colors.text.textSecondary},
  buttons: {flexDirection: 'row', gap: paddings.x4, marginTop: paddings.x8},
  button: {flex: 1},
}));
