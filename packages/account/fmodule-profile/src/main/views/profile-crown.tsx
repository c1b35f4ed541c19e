import {CrownsInfoModule} from '@lmco/smodule-crowns';
import {CrownProfileBtn, useCrownsStatusModule} from '@lmco/smodule-crowns/views';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {t} from '../texts';

/** Shows a crown beside the name if the customer has earned one this month. */
export const ProfileCrown = () => {
  const [{data}, module] = useCrownsStatusModule();
  useFocusedEffect(() => void module.refresh(), [module]);
  return CrownsInfoModule.isCrownsV2Enabled && data.crownType !== 'NONE' ? (
    <CrownProfileBtn
      handlePress={CrownsInfoModule.shared.open}
      accessibilityLabel={t('accessibility.crown')}
    />
  ) : null;
};
