import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Input, LockWhileSaving} from '@lmco/dsgn-sstm/views';
import {useField} from '@lmco/smodule-form/views';
import {View} from 'react-native';
import {t} from '../../texts';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {SelectedState} from '../state';

type Props = {
  readonly formId: string;
  readonly state: SelectedState;
  readonly dispatch: (msg: Msg) => void;
};

export const CodeInput = ({formId, state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {field, changeValue, handleBlur} = useField<string>(formId, 'code');
  const apply = () => {
    if (!state.isApplyButtonDisabled) dispatch(msgs.applyPromocode());
  };
  return (
    <View style={styles.entry}>
      <LockWhileSaving isSaving={state.isInputReadOnly}>
        <Input
          label={t('field')}
          value={field.value ?? ''}
          onChangeText={text => {
            changeValue(text);
            dispatch(msgs.formCodeChanged());
          }}
          onBlur={handleBlur}
          onSubmitEditing={apply}
          returnKeyType="done"
          autoCapitalize="characters"
          autoCorrect={false}
          autoComplete="off"
          maxLength={50}
          error={state.isInputError}
          // An empty line for the error, so that the sheet doesn't grow when it appears.
          helper={state.errorMessage || '\u00a0'}
          icon={state.isPromocodeEntered ? {name: IconNames.lineCross16, size: 16} : undefined}
          onIconPress={() => dispatch(msgs.clearInput())}
          iconAccessibilityLabel={t('clear')}
          prefixTestID="Promocode"
        />
      </LockWhileSaving>
      <ButtonDefault
        size="xl"
        title={{text: t('apply'), style: 'semibold'}}
        isLoading={state.isApplying}
        isDisabled={state.isApplyButtonDisabled || state.isApplying}
        onPress={apply}
        prefixTestID="PromocodeApply"
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  entry: {gap: paddings.x6, paddingHorizontal: paddings.x8},
}));
