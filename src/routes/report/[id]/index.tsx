export { ReportReasons as default } from '@/safety/report/ReportReasons';
