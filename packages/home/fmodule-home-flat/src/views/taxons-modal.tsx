import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {LineControlRadio, ModalContainer, PressArea} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {memo, useCallback} from 'react';
import {ScrollView, View} from 'react-native';
import type {HOME_FLAT_TAXONS_MODAL} from '../ids';
import {definitionId} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {State, Taxon} from '../state';
import {t} from '../texts';

export {t} from '../texts';

type ItemProps = {
  readonly taxon: Taxon;
  readonly index: number;
  readonly isChecked: boolean;
  readonly onPress: (index: number, id: number) => void;
};

export const ModalTaxonItem = memo(({taxon, index, isChecked, onPress}: ItemProps) => {
  const {styles} = useStyles(stylesheet);
  const press = () => onPress(index, taxon.id);
  return (
    <PressArea
      role="button"
      aria-label={t('accessibility.taxonLabel', {name: taxon.name})}
      onPress={press}
      style={styles.item}
    >
      <View aria-hidden>
        <LineControlRadio size="l" title={taxon.name} isChecked={isChecked} onPress={press} />
      </View>
    </PressArea>
  );
});

type Props = BoundScreenProps<State, Msg, ScreenParams<typeof HOME_FLAT_TAXONS_MODAL>>;

const TaxonsModal = ({state, dispatch, navigation}: Props) => {
  const {styles} = useStyles(stylesheet);
  const choose = useCallback(
    (index: number, id: number) => dispatch(msgs.taxonInModalPressed({index, id})),
    [dispatch],
  );
  const close = () => navigation.goBack();
  return (
    <ModalContainer
      onOverlayPress={close}
      modalHeader={{
        type: 'Header',
        title: t('category'),
        onClose: close,
        leaveLabel: t('accessibility.closeTaxonsModal'),
      }}
    >
      <ScrollView contentContainerStyle={styles.list}>
        {state.taxons.map((taxon, index) => (
          <ModalTaxonItem
            key={taxon.id}
            taxon={taxon}
            index={index}
            isChecked={taxon.id === state.activeTaxonId}
            onPress={choose}
          />
        ))}
      </ScrollView>
    </ModalContainer>
  );
};

/** Uses the instance of the screen, and doesn't end it. */
export const HomeFlatTaxonsModalView = connectToRoute<undefined, State, Msg>(
  definitionId as never,
  TaxonsModal,
);

const stylesheet = createStyleSheet(({paddings}) => ({
  list: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  item: {paddingVertical: paddings.x4},
}));
