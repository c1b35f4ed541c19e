import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ModalContainer} from '@lmco/dsgn-sstm/views';
import {CreateContactsForm} from '@lmco/smodule-b2b-company-contacts/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {ScrollView} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getCreateContactsState} from '../state';
import {t} from '../texts';
import {PreventClosing} from './prevent-closing';

export {t} from '../texts';

type Props = BoundScreenProps<ReturnType<typeof getCreateContactsState>, Msg>;

/** Asks the last representative who leaves for the company's contacts. */
const CreateCompanyContactsModal = ({state: {isLoading}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const close = isLoading ? undefined : () => dispatch(msgs.REJECT_LEAVE());
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID="CreateContacts"
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('contacts.title'),
        hasCloseButton: true,
        onClosePress: close,
        closeButtonProps: {isDisabled: isLoading},
        closeButtonAccessibilityLabel: t('header.close'),
      }}
    >
      {isLoading ? <PreventClosing /> : null}
      <ScrollView style={styles.list} contentContainerStyle={styles.content}>
        <CreateContactsForm
          description={t('contacts.description')}
          isBusy={isLoading}
          onSubmit={() => dispatch(msgs.CREATE_CONTACTS())}
        />
      </ScrollView>
    </ModalContainer>
  );
};

export const CreateCompanyContactsScreen = connectToRoute(
  moduleDefinition,
  CreateCompanyContactsModal,
  getCreateContactsState,
);

const stylesheet = createStyleSheet(({paddings}) => ({
  list: {flexGrow: 0},
  content: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
}));
