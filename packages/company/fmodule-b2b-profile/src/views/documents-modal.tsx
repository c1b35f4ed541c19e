import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ModalContainer} from '@lmco/dsgn-sstm/views';
import {DocumentLineItem} from '@lmco/fmodule-profile/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {t} from '../texts';

export {t} from '../texts';

/** Links to order a document and to see the ordered ones. */
const ModalDocuments = ({dispatch}: BoundScreenProps<null, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const close = () => dispatch(msgs.tapCloseDocuments());
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID="B2BDocuments"
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('documents'),
        hasCloseButton: true,
        onClosePress: close,
        closeButtonAccessibilityLabel: t('accessibility.close'),
      }}
    >
      <View style={styles.rows}>
        <DocumentLineItem
          title={t('orderDocument')}
          onPress={() => dispatch(msgs.tapOrderDocument())}
          testID="OrderDocument"
        />
        <DocumentLineItem
          title={t('orderedDocuments')}
          onPress={() => dispatch(msgs.tapOrderedDocuments())}
          testID="OrderedDocuments"
        />
      </View>
    </ModalContainer>
  );
};

export const B2bDocumentsModal = connectToRoute(moduleDefinition, ModalDocuments, () => null);

const stylesheet = createStyleSheet(({paddings}) => ({
  rows: {gap: paddings.x4, paddingBottom: paddings.x8},
}));
