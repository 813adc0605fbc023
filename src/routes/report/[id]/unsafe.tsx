export { ReportUnsafe as default } from '@/safety/report/ReportUnsafe';
