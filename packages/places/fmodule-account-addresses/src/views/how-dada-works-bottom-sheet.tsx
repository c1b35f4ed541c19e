import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomSheet, ButtonDefault, ButtonText, Typography} from '@lmco/dsgn-sstm/views';
import {getSharedAddressesLink} from '@lmco/smodule-app-config';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly isVisible: boolean;
  readonly onClose: () => void;
  /** Opens the web page with more information. */
  readonly onMorePress: (url: string) => void;
};

/** Explains what it means that an address is shared with the group's other services. */
export const HowDadaWorksBottomSheet = ({isVisible, onClose, onMorePress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const url = getSharedAddressesLink();
  return (
    <BottomSheet isVisible={isVisible} onCloseCallback={onClose} testID="HowDadaWorks">
      <View style={styles.content}>
        <Typography.H4Bold accessibilityRole="header" style={styles.text}>
          {t('shared.howTitle')}
        </Typography.H4Bold>
        <Typography.BodyM style={[styles.text, styles.description]}>{t('shared.how')}</Typography.BodyM>
        <View style={styles.button}>
          <ButtonDefault size="xl" title={t('shared.understood')} onPress={onClose} />
        </View>
        {url ? (
          <View style={styles.more}>
            <ButtonText title={t('shared.more')} disableAlignSelf onPress={() => onMorePress(url)} />
          </View>
        ) : null}
      </View>
    </BottomSheet>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  content: {padding: paddings.x8},
  text: {textAlign: 'center'},
  description: {marginTop: paddings.x4, color: colors.text.textSecondary},
  button: {marginTop: paddings.x8},
  more: {alignItems: 'center', marginTop: paddings.x4},
}));
