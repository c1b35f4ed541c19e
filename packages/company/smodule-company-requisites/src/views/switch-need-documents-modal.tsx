import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {LineControlRadio, ModalContainer} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';

export {t} from '../texts';

const ID = 'B2BNeedDocuments';
const OPTIONS = [
  {value: true, key: 'required'},
  {value: false, key: 'notRequired'},
] as const;

/** Asks whether the company wants documents for its accounting. */
const SwitchNeedDocumentsView = ({state, dispatch}: BoundProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const close = () => dispatch(msgs.closeSwitchNeedDocuments());
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={ID}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('switchNeedDocuments.title'),
        hasCloseButton: true,
        onClosePress: close,
        closeButtonAccessibilityLabel: t('accessibility.close'),
      }}
    >
      <View style={styles.options} role="radiogroup">
        {OPTIONS.map(({value, key}) => {
          const isChecked = state.isDocumentsRequired === value;
          return (
            <LineControlRadio
              key={key}
              size="m"
              isChecked={isChecked}
              title={{
                text: t(`switchNeedDocuments.${key}.option`),
                style: isChecked ? 'semibold' : 'regular',
              }}
              onPress={() => dispatch(msgs.switchNeedDocuments(value))}
              prefixTestID={`${ID}_${key}`}
            />
          );
        })}
      </View>
    </ModalContainer>
  );
};

export const SwitchNeedDocumentsModal = connect(moduleDefinition, SwitchNeedDocumentsView);

const stylesheet = createStyleSheet(({paddings}) => ({
  options: {
    gap: paddings.x12,
    paddingTop: paddings.x6,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x12,
  },
}));
