import {EPaddings} from '@lmco/dsgn-sstm';
import {ReplacementButton} from '@lmco/fmodule-replacement-policies/views';
import {ScrollToFieldAnchor} from '@lmco/smodule-form/views';
import {View} from 'react-native';
import {t} from '../checkout/texts';

type Props = {readonly formInstanceId: string; readonly testID?: string};

/** What whoever picks the goods should know. */
export const AssemblyBlock = ({formInstanceId, testID}: Props) => (
  <ScrollToFieldAnchor path={`${formInstanceId}_replacementPolicy`}>
    <View style={{marginTop: EPaddings.x4}}>
      <ReplacementButton
        title={t('fields.replacementPolicy.labelWithAssembly')}
        formInstanceId={formInstanceId}
        testID={testID}
      />
    </View>
  </ScrollToFieldAnchor>
);
