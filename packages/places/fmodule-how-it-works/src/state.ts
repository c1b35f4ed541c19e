export type State = {readonly hasInstruction: boolean};
