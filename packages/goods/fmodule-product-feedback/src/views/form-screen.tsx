import {useSpawnedModule} from '@lmco/core-runtime/views';
import * as z from '@lmco/core-schema';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  BottomSheetHeader,
  ButtonDefault,
  Input,
  Loader,
  LockWhileSaving,
  ModalCardContent,
  ModalContainer,
  Photo,
  Typography,
  usePicture,
} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {createFormField, useField} from '@lmco/smodule-form/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useUnsavedStateWarning} from '@lmco/smodule-navigation/views';
import type {Product} from '@lmco/smodule-products';
import {bindUnits, getShownImages} from '@lmco/smodule-products';
import {useHardwareBackPress, useStoredDraft} from '@lmco/utils-views/views';
import {ScrollView, View} from 'react-native';
import {DRAFT_KEY, MAX_FEEDBACK_LENGTH, PRODUCT_FEEDBACK_FORM_SCREEN} from '../ids';
import type {Msg} from '../messages';
import {createFeedbackMsgs, makeCreateFeedbackMsg, msgs} from '../messages';
import type {CreateFeedbackState, State} from '../state';
import {t} from '../texts';
import {Rate} from './rate';

export {t} from '../texts';

type HintProps = {readonly onPress: () => void};

/** Says that the review will be checked, and links to the rules. */
export const Hint = ({onPress}: HintProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <Typography.BodyXs style={styles.hint}>
      {t('feedbackForm.helpText')}
      <Typography.BodyXs style={styles.link} role="link" onPress={onPress}>
        {t('feedbackForm.linkText')}
      </Typography.BodyXs>
    </Typography.BodyXs>
  );
};

type HeaderProps = {readonly onClosePress: () => void};

/** Overlaps the photo. */
export const ProductFeedbackFormSheetHeader = ({onClosePress}: HeaderProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.header}>
      <BottomSheetHeader
        transparent
        hasCloseButton
        onClosePress={onClosePress}
        closeButtonProps={{style: 'secondary'}}
        closeButtonAccessibilityLabel={t('accessibility.close')}
        prefixTestID={PRODUCT_FEEDBACK_FORM_SCREEN}
      />
    </View>
  );
};

const DraftSchema = z.object({sku: z.string(), text: z.string()});

type TextProps = {
  readonly formId: string;
  readonly sku: string;
  readonly onChange: (text: string) => void;
};

const TextField = ({formId, sku, onChange}: TextProps) => {
  const {theme} = useStyles(stylesheet);
  const FormField = createFormField(formId);
  const {field, changeValue: write} = useField<string>(formId, 'text');
  useStoredDraft({
    key: DRAFT_KEY,
    shape: DraftSchema,
    value: {sku, text: field.value ?? ''},
    isTyped: true,
    restore: draft => {
      if (draft.sku !== sku) return;
      write(draft.text);
      onChange(draft.text);
    },
  });
  return (
    <FormField<string> fieldName="text">
      {([value, {changeValue, handleBlur, onSubmitEditing}]) => {
        const text = value ?? '';
        const change = (next: string) => {
          changeValue(next);
          onChange(next);
        };
        return (
          <Input
            size="l"
            type="underline"
            multiline
            textStyle="regular"
            label=""
            value={text}
            placeholder={t('feedbackForm.placeholder')}
            accessibilityLabel={t('feedbackForm.placeholder')}
            maxLength={MAX_FEEDBACK_LENGTH}
            helper={`${text.length}/${MAX_FEEDBACK_LENGTH}`}
            icon={
              text
                ? {name: IconNames.notificationCrossRound16, color: theme.colors.text.textSecondary}
                : undefined
            }
            iconAccessibilityLabel={t('feedbackForm.clear')}
            onIconPress={() => change('')}
            onChangeText={change}
            onBlur={handleBlur}
            onSubmitEditing={onSubmitEditing}
            prefixTestID={PRODUCT_FEEDBACK_FORM_SCREEN}
          />
        );
      }}
    </FormField>
  );
};

type BodyProps = {
  readonly product: Product;
  readonly form: CreateFeedbackState;
  readonly dispatch: (message: Msg) => void;
};

const Body = ({product, form, dispatch}: BodyProps) => {
  const {styles} = useStyles(stylesheet);
  const isUnconfirmed = useCheckAdult();
  const uri = getShownImages(product, !isUnconfirmed)[0]?.smallUrl;
  const source = usePicture(uri);
  const {formId, score, isLoading, withoutSubmitDisable} = form;
  const rate = (value: number) =>
    dispatch(makeCreateFeedbackMsg(createFeedbackMsgs.UPDATE_SCORE({score: value})));
  return (
    <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
      <LockWhileSaving isSaving={isLoading}>
        <View style={styles.product}>
          <Photo source={source} width={88} radius={20} />
          <Typography.H4Bold numberOfLines={2} style={styles.name}>
            {bindUnits(product.name)}
          </Typography.H4Bold>
          <Rate rate={score} onPress={rate} testID={PRODUCT_FEEDBACK_FORM_SCREEN} />
        </View>
        {formId === null ? (
          <Loader />
        ) : (
          <TextField
            formId={formId}
            sku={product.sku}
            onChange={text => dispatch(makeCreateFeedbackMsg(createFeedbackMsgs.TEXT_CHANGED(text)))}
          />
        )}
      </LockWhileSaving>
      <Hint onPress={() => dispatch(msgs.OPEN_REVIEW_POLICIES())} />
      <ButtonDefault
        size="xl"
        title={{text: t('feedbackForm.send'), style: 'semibold'}}
        isLoading={isLoading}
        isDisabled={score === 0 && !withoutSubmitDisable}
        onPress={() => dispatch(makeCreateFeedbackMsg(createFeedbackMsgs.CREATE_FEEDBACK()))}
        prefixTestID={`${PRODUCT_FEEDBACK_FORM_SCREEN}Send`}
      />
    </ScrollView>
  );
};

const CLOSE_ONE_SCREEN = {popCount: 1};

const hasUnsavedChanges = ({createFeedbackState: form}: State): boolean =>
  form.isChangedText || form.isChangedRating;

/**
 * The form to write a review. The product's module instance keeps the text, even while the form is closed.
 */
export const ProductFeedbackFormScreen = ({
  route,
}: ScreenProps<ScreenParams<typeof PRODUCT_FEEDBACK_FORM_SCREEN>>) => {
  const {styles} = useStyles(stylesheet);
  const [state, dispatch] = useSpawnedModule<State | undefined, Msg>(route.params.instanceID);
  useUnsavedStateWarning<State>(route.params.instanceID, hasUnsavedChanges, {isInputKeptBelow: true});
  const close = () => dispatch(msgs.closePressed(CLOSE_ONE_SCREEN));
  useHardwareBackPress(() => {
    dispatch(msgs.backPressed());
    return true;
  });
  if (!state) return null;
  const {createFeedbackState: form, product} = state;
  return (
    <ModalContainer onOverlayPress={close} isRoundedTopAndroid prefixTestID={PRODUCT_FEEDBACK_FORM_SCREEN}>
      {form.isConfirmCloseModalVisible ? (
        <View style={styles.question}>
          <ModalCardContent
            title={t('feedbackForm.close.title')}
            description={t('feedbackForm.close.text')}
            buttons={[
              {
                key: 'stay',
                type: 'default',
                size: 'xl',
                title: t('feedbackForm.close.stay'),
                onPress: () => dispatch(msgs.closingCancelled()),
              },
              {
                key: 'leave',
                type: 'default',
                size: 'xl',
                buttonStyle: 'secondary',
                title: t('feedbackForm.close.leave'),
                onPress: () => dispatch(msgs.close(CLOSE_ONE_SCREEN)),
              },
            ]}
          />
        </View>
      ) : (
        <>
          <Body product={product} form={form} dispatch={dispatch} />
          <ProductFeedbackFormSheetHeader onClosePress={close} />
        </>
      )}
    </ModalContainer>
  );
};
ProductFeedbackFormScreen.displayName = 'ProductFeedbackFormScreen';

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  header: {position: 'absolute', top: 0, left: 0, right: 0},
  question: {flexShrink: 1, paddingTop: paddings.x8},
  scroll: {flexGrow: 0},
  body: {gap: paddings.x8, padding: paddings.x8, paddingTop: paddings.x12},
  product: {...components.aic, gap: paddings.x4},
  name: {textAlign: 'center'},
  hint: {textAlign: 'center', color: colors.text.textTertiary},
  link: {textDecorationLine: 'underline', color: colors.text.textPrimary},
}));
