import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  BlockNotice,
  ButtonDefault,
  ClosableModalContainer,
  Hints,
  Illustration,
  Input,
  LockWhileSaving,
  TextScroller,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {Skeleton} from '@lmco/utils-modals/views';
import {useEffect, useState} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {EAddRetailerCardKeyboardType} from '../server';
import type {State} from '../state';
import {isLoadedState} from '../state';
import {t} from '../texts';

export {t} from '../texts';

type Props = Pick<BoundScreenProps<State, Msg>, 'state' | 'dispatch'>;

const MAX_NUMBER_LENGTH = 19;

/** The characters to remove from a typed or pasted number, so that it has the retailer's format. */
const INVALID_CHARACTERS = {
  [EAddRetailerCardKeyboardType.DEFAULT]: /[\s\-‐-―]/g,
  [EAddRetailerCardKeyboardType.NUMBER_PAD]: /\D/g,
};

const CardForm = ({state: {info, retailer, isProcessing, errorMessage, phone}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const [cardNumber, setCardNumber] = useState('');
  const isByPhone = retailer?.registrationFlow === 'BY_PHONE';
  if (!info) return null;
  const {keyboardType} = info;
  const number = cardNumber.replace(INVALID_CHARACTERS[keyboardType], '');
  return (
    <>
      <TextScroller style={styles.scroller} contentContainerStyle={styles.content}>
        <Illustration source={{uri: info.image}} width={80} height={80} />
        <Typography.H4Bold style={styles.centred} accessibilityRole="header">
          {info.title}
        </Typography.H4Bold>
        <Typography.BodyM style={styles.about}>{info.description}</Typography.BodyM>
        {isByPhone ? (
          <Typography.BodyL style={styles.centred}>{t('byPhone', {phone})}</Typography.BodyL>
        ) : (
          <LockWhileSaving isSaving={isProcessing}>
            <View style={styles.field}>
              <Input
                label={t('cardNumber')}
                value={cardNumber}
                onChangeText={setCardNumber}
                keyboardType={keyboardType}
                autoCapitalize="characters"
                autoCorrect={false}
                maxLength={MAX_NUMBER_LENGTH + 4}
                error={errorMessage !== ''}
                // An empty line for the error, so that the sheet doesn't grow when it appears.
                helper={errorMessage || '\u00a0'}
                prefixTestID="RetailerCardNumber"
              />
            </View>
          </LockWhileSaving>
        )}
        {isByPhone && errorMessage ? (
          <Typography.BodyM style={styles.problem} accessibilityRole="alert">
            {errorMessage}
          </Typography.BodyM>
        ) : null}
        <Hints hints={info.hints} onHintLinkPress={link => dispatch(msgs.HINT_CLICKED({link}))} />
      </TextScroller>
      <View style={styles.button}>
        <ButtonDefault
          size="xl"
          buttonStyle="primary"
          title={info.addCardButton.title}
          isLoading={isProcessing}
          isDisabled={isProcessing || (!isByPhone && number === '')}
          prefixTestID="AddRetailerCard"
          onPress={() => dispatch(msgs.ADD_CARD({addCardData: isByPhone ? {} : {cardNumber: number}}))}
        />
      </View>
    </>
  );
};

const Body = ({state, dispatch}: Props) => {
  if (isLoadedState(state)) return <CardForm state={state} dispatch={dispatch} />;
  if (state.type === 'LOADING') return <Skeleton />;
  const isGuest = state.type === 'GUEST';
  return (
    <BlockNotice
      text={isGuest ? t('errors.guest') : t('errors.unknown')}
      buttonText={isGuest ? t('signIn') : t('retry')}
      onPress={() => dispatch(isGuest ? msgs.SIGN_IN() : msgs.RETRY())}
    />
  );
};

/** Adds the card of one retailer, by its number or by the customer's phone number. */
const AddCardModal = ({state, dispatch}: Props) => {
  useScreenNameAnnounce(t('accessibility.screenName'));
  const isLoaded = isLoadedState(state);
  useEffect(() => {
    if (isLoaded) dispatch(msgs.MODAL_VIEWED());
  }, [isLoaded, dispatch]);
  return (
    <ClosableModalContainer testID="AddRetailerCardModal" onClosePress={() => dispatch(msgs.MODAL_CLOSED())}>
      <Body state={state} dispatch={dispatch} />
    </ClosableModalContainer>
  );
};

export const AddRetailerCardModal = connectToRoute(moduleDefinition, AddCardModal);

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  scroller: {flexGrow: 0},
  content: {...components.aic, gap: paddings.x4, paddingHorizontal: paddings.x8},
  centred: {textAlign: 'center'},
  about: {textAlign: 'center', color: colors.text.textSecondary},
  field: {alignSelf: 'stretch', paddingVertical: paddings.x4},
  problem: {textAlign: 'center', color: colors.text.textNegative},
  button: {padding: paddings.x8, paddingTop: paddings.x12},
}));
