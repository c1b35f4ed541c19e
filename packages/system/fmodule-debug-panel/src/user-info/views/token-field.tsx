import {CopyableField} from '@lmco/dsgn-sstm/views';
import {maskToken} from '../../masked';
import type {CopiedField} from '../../panel/model';

type Props = {
  readonly title: string;
  readonly token?: string;
  readonly optionalText?: string;
  readonly onCopy: (field: CopiedField) => void;
};

/** Whoever looks over the shoulder, or gets a picture of the screen, doesn't learn the token. */
export const TokenField = ({title, token, optionalText, onCopy}: Props) => (
  <CopyableField
    title={title}
    value={token && maskToken(token)}
    optionalText={optionalText}
    onCopy={() => token && onCopy({title, value: token})}
  />
);
