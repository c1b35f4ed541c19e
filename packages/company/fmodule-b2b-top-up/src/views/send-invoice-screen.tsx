import {EMAIL} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, LockWhileSaving, ModalContainer} from '@lmco/dsgn-sstm/views';
import {formatBalance} from '@lmco/smodule-b2b-company-balance';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useState} from 'react';
import {ScrollView} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {getSendInvoiceScreenState} from '../selectors';
import {t} from '../texts';
import {EmailInput, InvoiceBanner} from './parts';

export {t} from '../texts';

const ID = 'B2BSendInvoice';

type Props = BoundScreenProps<ReturnType<typeof getSendInvoiceScreenState>, Msg>;

/** Asks for the email address that the invoice is sent to. */
export const SendInvoice = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {isLoading, amount, companyName, defaultEmail, isDownloading} = state;
  const [email, setEmail] = useState(defaultEmail ?? '');
  const [isWrong, setWrong] = useState(false);
  const close = () => dispatch(msgs.TAP_GO_BACK());
  const send = () => {
    const typed = email.trim();
    setWrong(!EMAIL.test(typed));
    if (EMAIL.test(typed)) dispatch(msgs.SUBMIT_SEND_BY_EMAIL(typed));
  };
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={ID}
      modalHeader={{
        type: 'BottomSheetHeader',
        hasCloseButton: true,
        onClosePress: close,
        closeButtonAccessibilityLabel: t('accessibility.close'),
      }}
    >
      <ScrollView style={styles.list} contentContainerStyle={styles.content}>
        <InvoiceBanner
          title={t('invoice.title', {amount: formatBalance(amount)})}
          description={t('invoice.description', {company: companyName})}
        />
        <LockWhileSaving isSaving={isLoading}>
          <EmailInput
            value={email}
            helper={isWrong ? t('invoice.emailWrong') : undefined}
            isWrong={isWrong}
            onChange={text => {
              setEmail(text);
              setWrong(false);
            }}
            onSubmit={send}
          />
        </LockWhileSaving>
        <ButtonDefault
          size="xl"
          title={t('invoice.send')}
          isLoading={isLoading}
          onPress={send}
          prefixTestID={`${ID}_send`}
        />
        <ButtonDefault
          size="xl"
          buttonStyle="secondary"
          title={t('invoice.download')}
          isLoading={isDownloading}
          onPress={() => dispatch(msgs.TAP_DOWNLOAD_INVOICE())}
          prefixTestID={`${ID}_download`}
        />
      </ScrollView>
    </ModalContainer>
  );
};

export const SendInvoiceScreen = connectToRoute(moduleDefinition, SendInvoice, getSendInvoiceScreenState);

const stylesheet = createStyleSheet(({paddings}) => ({
  list: {flexGrow: 0},
  content: {
    gap: paddings.x8,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
  },
}));
