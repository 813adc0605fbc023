export { ReportDetails as default } from '@/safety/report/ReportDetails';
