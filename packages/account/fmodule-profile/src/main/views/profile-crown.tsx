import {CrownsInfoModule} from '@lmco/smodule-crowns';
import {CrownProfileBtn, useCrownsStatusModule} from '@lmco/smodule-crowns/views';
import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import {t} from '../texts';

/** Who wears a crown this month sees it beside their name. */
export const ProfileCrown = () => {
  const [{data}, module] = useCrownsStatusModule();
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) module.refresh();
  }, [isFocused, module]);
  return CrownsInfoModule.isCrownsV2Enabled && data.crownType !== 'NONE' ? (
    <CrownProfileBtn
      handlePress={CrownsInfoModule.shared.open}
      accessibilityLabel={t('accessibility.crown')}
    />
  ) : null;
};
