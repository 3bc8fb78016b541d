export const CONTRACT_UPDATE_NOTICE_MODAL = 'contractUpdateNotice';

export interface ContractUpdateNoticeData {
  /** Shown as the server gives it. */
  cutOffDate?: string;
  noticeType: 'staffer' | 'client';
  /** Nothing can be applied for or posted until the new terms are accepted. */
  isShiftsBlocked: boolean;
  allowClose: boolean;
}
