import {useModel} from '@lmco/core-models/views';
import {CopyableField} from '@lmco/dsgn-sstm/views';
import type {CopiedField} from '../../panel/model';
import {useDebugPanelModule} from '../../panel/module';
import {t} from '../../texts';
import {TokenField} from './token-field';

/** The two ids by which the support team finds a customer's device. */
export const ProdContent = ({onCopy}: {readonly onCopy: (field: CopiedField) => void}) => {
  const {data} = useModel(useDebugPanelModule().Models.DebugUserInfo.create).state;
  return (
    <>
      <CopyableField title={t('userInfo.anonymousId')} value={data.anonymousId} onCopy={onCopy} />
      <TokenField
        title={t('userInfo.remoteMessagingToken')}
        token={data.remoteNotificationsToken}
        onCopy={onCopy}
      />
    </>
  );
};
