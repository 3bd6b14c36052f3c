import { useState } from 'react';
import { ScrollView } from 'react-native';
import { apiPedirConfirmacaoDeEmail, type MinhasEntidades } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { Aviso, BackHeader, Carregado, Escolha, Pilha, Screen, Text } from '@/ui';
import { EmailPorConfirmar } from '../EmailPorConfirmar';
import { LinhasDoDesfecho } from '../LinhasDoDesfecho';
import { SEM_CODIGOS } from '../pessoal/cargos';
import { Pessoas } from '../pessoal/Pessoas';
import { type Desfecho, useDesfecho } from '../useDesfecho';
import { Comecar } from './Comecar';
import { Entidade } from './Entidade';
import { oQueOferece, textoDoPapel } from './regras';
import { usePaginaDoClube } from './usePaginaDoClube';

/** Where a director registers a club, proves it and names its people. */
export function SubscricaoScreen() {
  const { t } = useI18n();
  const pagina = usePaginaDoClube();
  const desfecho = useDesfecho();
  const { minhas, clube, recarregar } = pagina;
  // After a success the page stays, and a reload that fails has its own line.
  const semRede = (minhas.semRede || clube.semRede) && !desfecho.aviso;

  return (
    <Screen scroll={false}>
      <BackHeader title={clube.dados?.entidade.nome ?? t('subscricao.title')} />
      {semRede ? (
        <Aviso tipo="falha" texto={t('subscricao.semRede')} botao={{ label: t('common.retry'), onPress: recarregar }} />
      ) : (
        <LinhasDoDesfecho desfecho={desfecho} recarga={pagina.falhaDaRecarga} repetir={recarregar} />
      )}
      {/* Without network the page is only hidden, so that what was typed is there when the network is back. */}
      <ScrollView
        style={semRede && { display: 'none' }}
        tabIndex={0}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <Carregado carga={{ ...minhas, recarregar }} semLogin={t('clube.semLogin')}>
          {(dados) => <Conteudo minhas={dados} pagina={pagina} desfecho={desfecho} />}
        </Carregado>
      </ScrollView>
    </Screen>
  );
}

interface ConteudoProps {
  minhas: MinhasEntidades;
  pagina: ReturnType<typeof usePaginaDoClube>;
  desfecho: Desfecho;
}

function Conteudo({ minhas, pagina, desfecho }: ConteudoProps) {
  const { t } = useI18n();
  const { id, clube, recarregar } = pagina;
  // The typed codes outlast the staff card, which goes while another club loads.
  const [codigos, setCodigos] = useState(SEM_CODIGOS);
  const { fazer: enviarLink } = useAcao(async ({ token }) => {
    await apiPedirConfirmacaoDeEmail(token);
    desfecho.avisar(t('clube.linkEnviado'));
  }, desfecho.naLinha);
  const papel = clube.dados ? ` · ${t(textoDoPapel(clube.dados.papel))}` : '';

  return (
    <Pilha gap={12}>
      <Text letra="nota">{id === null ? t('subscricao.subNada') : t('subscricao.subClube') + papel}</Text>
      {minhas.geridas.length > 1 && (
        <Escolha
          label={t('clube.title')}
          opcoes={minhas.geridas.map((gerida) => ({ value: gerida.id, label: gerida.nome }))}
          value={id}
          onChange={pagina.escolher}
        />
      )}
      {!minhas.email_confirmado && <EmailPorConfirmar texto={t('subscricao.confirmaPrimeiro')} enviar={enviarLink} />}
      {id === null ? (
        <Comecar minhas={minhas} desfecho={desfecho} aoRegistar={pagina.mostrarRegistado} recarregar={recarregar} />
      ) : (
        <Carregado carga={clube}>
          {(dados) => (
            <>
              <Entidade dados={dados} desfecho={desfecho} carga={clube} />
              <Pessoas
                dados={dados}
                desfecho={desfecho}
                recarregar={recarregar}
                codigos={codigos}
                setCodigos={setCodigos}
                pode={oQueOferece(dados)}
              />
            </>
          )}
        </Carregado>
      )}
    </Pilha>
  );
}
