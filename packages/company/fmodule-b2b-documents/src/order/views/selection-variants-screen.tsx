import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ModalContainer, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {combineTestID} from '@lmco/utils-views';
import {ScrollView} from 'react-native';
import type {Msg} from '../messages';
import {closeModal, makeSelectVariant} from '../messages';
import {moduleDefinition} from '../module';
import {getSelectionProps} from '../state';
import {t} from '../texts';

export {t} from '../texts';

type ItemProps = {
  readonly text: string;
  readonly unique: string | number;
  readonly disabled: boolean;
  readonly isChosen: boolean;
  readonly testID: string;
  readonly onPress: (unique: string | number) => void;
};

export const SelectionListItem = ({text, unique, disabled, isChosen, testID, onPress}: ItemProps) => {
  const {styles} = useStyles(stylesheet, {disabled});
  const Text = isChosen ? Typography.BodyLBold : Typography.BodyL;
  return (
    <PressArea
      role="radio"
      aria-checked={isChosen}
      isDisabled={disabled}
      onPress={() => onPress(unique)}
      style={({pressed}) => [styles.item, pressed && styles.pressed]}
      testID={testID}
    >
      <Text style={styles.text} numberOfLines={1}>
        {text}
      </Text>
    </PressArea>
  );
};

type Props = BoundScreenProps<ReturnType<typeof getSelectionProps>, Msg>;

/** A press on an option chooses it and closes the bottom sheet. */
const SelectionVariants = ({state: {list, chosen, items}, dispatch, route}: Props) => {
  const {styles} = useStyles(stylesheet, {disabled: false});
  const testID = route.name;
  const close = () => dispatch(closeModal);
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={testID}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: list ? t(`main.${list}.label`) : '',
        hasCloseButton: true,
        onClosePress: close,
        closeButtonAccessibilityLabel: t('accessibility.close'),
      }}
    >
      <ScrollView style={styles.list} contentContainerStyle={styles.content} role="radiogroup">
        {items.map(({value, title, disabled}) => (
          <SelectionListItem
            key={value}
            text={title}
            unique={value}
            disabled={disabled}
            isChosen={value === chosen}
            onPress={unique => dispatch(makeSelectVariant(unique))}
            testID={combineTestID(testID, String(value))}
          />
        ))}
      </ScrollView>
    </ModalContainer>
  );
};

export const SelectionVariantsScreen = connectToRoute(moduleDefinition, SelectionVariants, getSelectionProps);

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  list: {flexGrow: 0},
  content: {paddingBottom: paddings.x4},
  item: {minHeight: 48, justifyContent: 'center', paddingHorizontal: paddings.x8},
  pressed: {backgroundColor: colors.surface.surfaceSolidTertiary},
  text: {
    variants: {
      disabled: {true: {color: colors.text.textTertiary}, false: {color: colors.text.textPrimary}},
    },
  },
}));
