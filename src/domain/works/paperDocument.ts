/** A homework, paper or answer sheet on the server. */
export interface PaperDocument {
  qbrId: string;
  qbrName: string;
  qbrUrl: string;
  /** The document with its answers. */
  answerUrl?: string;
}
