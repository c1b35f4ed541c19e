import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomSheet, ButtonDefault} from '@lmco/dsgn-sstm/views';
import {Conditions} from '@lmco/fmodule-promo-code-info-new/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly terms: readonly string[];
  readonly isVisible: boolean;
  readonly onClose: () => void;
};

export const TermsSheet = ({terms, isVisible, onClose}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <BottomSheet title={t('terms.title')} isVisible={isVisible} onCloseCallback={onClose} hasCloseButton>
      <View style={styles.content}>
        <Conditions conditions={terms} />
        <ButtonDefault size="xl" title={t('terms.button')} onPress={onClose} />
      </View>
    </BottomSheet>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  content: {gap: paddings.x12, padding: paddings.x8},
}));
