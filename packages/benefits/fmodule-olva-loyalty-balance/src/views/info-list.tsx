import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock} from '@lmco/dsgn-sstm/views';
import type {OlvaLoyaltyStatusInfo} from '@lmco/smodule-olva-loyalty-info';
import {getLoyaltyInfoTexts} from '@lmco/smodule-olva-loyalty-info';
import {InfoRows} from '../labels/info-rows';

type Props = {readonly info: OlvaLoyaltyStatusInfo | undefined};

/** Information that members may want to read again. */
export const InfoList = ({info}: Props) => {
  const {styles} = useStyles(stylesheet);
  return info && (info.retailersBanner || getLoyaltyInfoTexts(info.banners).length > 0) ? (
    <PageBlock style={styles.list} testID="LoyaltyInfoList">
      <InfoRows {...info} />
    </PageBlock>
  ) : null;
};

const stylesheet = createStyleSheet(({paddings}) => ({list: {gap: paddings.x8}}));
