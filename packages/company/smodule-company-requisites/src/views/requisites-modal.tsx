import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {isEqual} from '@lmco/core-utils';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ModalContainer, PressArea, RadioMark, Typography} from '@lmco/dsgn-sstm/views';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {t} from '../texts';
import {RequisitesDescription} from './parts';
import {getRequisitesModalState} from './selectors';

export {t} from '../texts';

const ID = 'B2BSelectRequisites';

type Props = BoundProps<ReturnType<typeof getRequisitesModalState>, Msg>;

/** A press on an option chooses it and closes the bottom sheet. */
const RequisitesModalView = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {chosenId, options, isOnlyWithEdm} = state;
  const close = () => dispatch(msgs.closeRequisitesSelection());
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={ID}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('selectRequisites.title'),
        hasCloseButton: true,
        onClosePress: close,
        closeButtonAccessibilityLabel: t('accessibility.close'),
      }}
    >
      <ScrollView style={styles.list} contentContainerStyle={styles.content}>
        {isOnlyWithEdm ? (
          <View style={styles.note}>
            <Typography.BodyM>{t('widget.onlyWithEdm')}</Typography.BodyM>
            <ButtonDefault
              size="m"
              buttonStyle="secondary"
              title={t('widget.connectEdm')}
              onPress={() => dispatch(msgs.connectEdm())}
              prefixTestID={`${ID}_connect`}
            />
          </View>
        ) : null}
        <View role="radiogroup">
          {options.map(({requisites, isDisabled}) => (
            <PressArea
              key={requisites.id}
              role="radio"
              aria-checked={requisites.id === chosenId}
              isDisabled={isDisabled}
              onPress={() => dispatch(msgs.selectRequisites({id: requisites.id}))}
              style={({pressed}) => [styles.option, pressed && styles.pressed, isDisabled && styles.disabled]}
              testID={`${ID}_${requisites.id}`}
            >
              <RequisitesDescription requisites={requisites} isDisabled={isDisabled} />
              <RadioMark isChecked={requisites.id === chosenId} isDisabled={isDisabled} />
            </PressArea>
          ))}
        </View>
        <ButtonDefault
          size="xl"
          buttonStyle="secondary"
          title={t('selectRequisites.add')}
          icon={{name: IconNames.linePlus16}}
          onPress={() => dispatch(msgs.openCreateRequisites())}
          prefixTestID={`${ID}_add`}
        />
      </ScrollView>
    </ModalContainer>
  );
};

export const RequisitesModal = connect(
  moduleDefinition,
  RequisitesModalView,
  getRequisitesModalState,
  isEqual,
);

const stylesheet = createStyleSheet(({components, paddings}) => ({
  list: {flexGrow: 0},
  content: {
    gap: paddings.x8,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
  },
  note: {gap: paddings.x6, alignItems: 'flex-start'},
  option: {...components.rowAI, gap: paddings.x8, paddingVertical: paddings.x6},
  pressed: {opacity: 0.6},
  disabled: {opacity: 0.48},
}));
