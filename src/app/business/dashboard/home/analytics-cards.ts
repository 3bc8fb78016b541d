/*
 * Turns the summary of a client's shifts into four cards of finished text, so that a component has
 * nothing left to count. The upcoming periods feed the first two cards through byPeriod, and the
 * first completed record feeds the other two. Missing counts become 0 on the way, so a summary
 * with empty lists still yields four cards.
 */
import type { ClientShiftsSummary, ShiftPeriodSummary } from '@app/records/app-settings';

interface AnalyticsItem {
  icon: string;
  text: string;
  subAnalytics?: { text: string }[];
}

export interface AnalyticsCardData {
  totalShifts: number;
  headingText: string;
  analyticsData: AnalyticsItem[];
  navigateLinkText?: string;
  navigateRoute?: string;
}

type Line = [count: keyof ShiftPeriodSummary, icon: string, words: string];

const sum = (counts: readonly number[]): number => counts.reduce((total, count) => total + count, 0);

export function analyticsCards(summary: ClientShiftsSummary): AnalyticsCardData[] {
  const periods = summary.upcomingShiftsSummary;
  const past = summary.completedShiftsSummary?.at(0);
  const completed = past?.totalCompletedShifts || 0;
  // Icon, count and word of each line in the last card. The same rows give its total: 2 open, 3
  // filled, 4 completed and 1 cancelled make 10.
  const totals = [
    ['fa-door-open', past?.totalOpenVacancies || 0, 'Open'],
    ['fa-user-circle', past?.totalFilledVacancies || 0, 'filled'],
    ['fa-check-square', completed, 'completed'],
    ['fa-times-circle', past?.totalCancelledContractors || 0, 'Cancelled'],
  ] as const;
  return [
    {
      headingText: 'Open requests',
      ...byPeriod(periods, [
        ['openRequestWithApplicants', 'fa-hand-paper', 'With applicants'],
        ['openRequestWithoutApplicants', 'fa-exclamation-circle', 'Without'],
      ]),
      navigateLinkText: 'Go to open requests',
      navigateRoute: 'company-dashboard/shift-requests/open/all',
    },
    {
      headingText: 'Filled requests',
      ...byPeriod(periods, [
        ['partiallyFilledShifts', 'fa-calendar', 'Partially filled'],
        ['fullyFilledShifts', 'fa-calendar-week', 'fully filled'],
      ]),
      navigateLinkText: 'See filled requests',
      navigateRoute: 'company-dashboard/shift-requests/filled/all',
    },
    {
      headingText: 'Completed shifts',
      totalShifts: completed,
      analyticsData: [{ icon: 'fa-clock', text: `${((past?.totalMinutesWorked || 0) / 60).toFixed(2)} Hours worked` }],
      navigateLinkText: 'Review completed',
      navigateRoute: 'company-dashboard/previous-rostlies',
    },
    {
      headingText: 'Total shifts',
      totalShifts: sum(totals.map(([, count]) => count)),
      analyticsData: totals.map(([icon, count, words]) => ({ icon, text: `${count} ${words}` })),
    },
  ];
}

/**
 * Adds up the periods for a card and its lines. With 1, 2, 3 and 4 under one key, that line reads
 * 10 and its sub-line names the four counts; the card's total is the sum over its lines.
 */
function byPeriod(periods: readonly ShiftPeriodSummary[], lines: readonly Line[]) {
  // The position in the list is the meaning: 0 today, 1 tomorrow, 2 this week, 3 this month. A
  // shorter list gives 0 for the rest.
  const countsOf = ([count]: Line): number[] => [0, 1, 2, 3].map((index) => periods.at(index)?.[count] || 0);
  return {
    totalShifts: sum(lines.flatMap(countsOf)),
    analyticsData: lines.map((line): AnalyticsItem => {
      const [today, tomorrow, week, month] = countsOf(line);
      const text = `${today} Scheduled for today, ${tomorrow} tomorrow, ${week} this week, and ${month} this month.`;
      return { icon: line[1], text: `${today + tomorrow + week + month} ${line[2]}`, subAnalytics: [{ text }] };
    }),
  };
}
